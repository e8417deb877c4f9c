namespace Mirevale.Hud.Stages;

/// <summary>Creates the buttons of control screens. They're in similar places on all of them, so players can find them without looking.</summary>
static class StageButtons
{
    internal const float LargeSize = 104;

    public static MButton CreateHoldButton(string icon, InputAction key) => UiKit.IconButton(icon, HudTemplates.ButtonSize).Silent().ShowingKey(key);

    /// <summary>Creates a large button for whatever most players want to do next. Also assigns Space and Enter, because a mouse can't hold two buttons at once.</summary>
    public static MButton CreateLargeButton(string icon) => CreateKeylessButton(icon).WithSpaceAndEnter();

    /// <summary>Like <see cref="CreateLargeButton"/>, but without keys, e.g. for showing the button in a tip.</summary>
    internal static MButton CreateKeylessButton(string icon) => UiKit.IconButton(icon, LargeSize, Palette.Sun).Silent();

    /// <summary>Creates a group with the aiming controls at the bottom left, and the jump controls at the bottom right. Hidden at first.</summary>
    public static SceneObject CreateAimGroup(UiElement[] aimControls, UiElement[] jumpControls) => new("aim", active: false)
    {
        UiRect.Fill(), new UiGroup(),
        UiKit.Corner(Anchor.BottomLeft, aimControls),
        UiKit.Corner(Anchor.BottomRight, jumpControls),
    };
}
