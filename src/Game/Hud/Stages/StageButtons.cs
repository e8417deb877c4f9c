namespace Mirevale.Hud.Stages;

/// <summary>Builds the buttons of stages. They lie where those of the free figure do, so that thumbs find them in flight.</summary>
static class StageButtons
{
    internal const float LargeSize = 124;

    public static MButton CreateHoldButton(string icon, InputAction key) => UiKit.IconButton(icon, HudTemplates.LargeButtonSize).Silent().ShowingKey(key);

    /// <summary>What most players want next. It has keys, since one mouse can't hold two buttons at a time.</summary>
    public static MButton CreateLargeButton(string icon) => CreateKeylessButton(icon).WithMainKeys();

    /// <summary>The same without a key, to be shown in a tip.</summary>
    internal static MButton CreateKeylessButton(string icon) => UiKit.IconButton(icon, LargeSize, Palette.Sun).Silent();

    /// <summary>To aim, and to jump.</summary>
    public static SceneObject CreateAimGroup(Element[] aim, Element[] jump) => new("aim", active: false)
    {
        UiRect.Fill(), new UiGroup(),
        UiKit.Corner(Anchor.BottomLeft, aim),
        UiKit.Corner(Anchor.BottomRight, jump),
    };
}
