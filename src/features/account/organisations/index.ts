export { default as CellSelectOrg } from './CellSelectOrg.vue'
export { default as OrgPickerInput } from './OrgPickerInput.vue'
