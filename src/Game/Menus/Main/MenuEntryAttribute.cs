namespace Mirevale.Menus.Main;

/// <summary>Marks the method that gives a <see cref="MenuEntry"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MenuEntryAttribute : Attribute;
