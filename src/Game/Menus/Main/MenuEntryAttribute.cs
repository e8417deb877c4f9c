namespace Mirevale.Menus.Main;

/// <summary>Marks a method that returns a <see cref="MenuEntry"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MenuEntryAttribute : Attribute;
