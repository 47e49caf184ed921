/** A Tabler icon, for tables in code. Templates write <IconMapPin /> and import nothing. */
declare module '~icons/*' {
  import type { FunctionalComponent } from 'vue'
  const icon: FunctionalComponent
  export default icon
}
