import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import type { TokenModel } from '@/api/account/account'

/** The login token of the current account. Only the session's own functions write it; it is stored with the user. */
export const useTokenStore = defineStore('token', () => {
  const tokenModel = ref<TokenModel | null>(null)
  const token = computed(() => tokenModel.value?.token ?? '')
  const isLogin = computed(() => token.value !== '')

  function setTokenModel(model: TokenModel) {
    tokenModel.value = { ...model, token: model.targetToken || model.token }
  }
  function clearToken() {
    tokenModel.value = null
  }
  return { tokenModel, token, isLogin, setTokenModel, clearToken }
})
