namespace Mirevale.Hud.Stages;

/// <summary>Builds the buttons of stages. They lie where those of the free figure do, so that thumbs find them in flight.</summary>
static class StageButtons
{
    internal const float LargeSize = 124;

    public static MButton Held(string icon, InputAction key) => Make.IconButton(icon, HudTemplates.LargeButton).Silent().Showing(key);

    /// <summary>What most players want next. It has keys, since one mouse can't hold two buttons at a time.</summary>
    public static MButton Large(string icon) => Picture(icon).WithMainKeys();

    /// <summary>The same without a key, to be shown in a tip.</summary>
    internal static MButton Picture(string icon) => Make.IconButton(icon, LargeSize, Paint.Sun).Silent();

    /// <summary>To aim, and to jump.</summary>
    public static SceneObject AimGroup(Element[] aim, Element[] jump) => new("aim", active: false)
    {
        UiRect.Fill(), new UiGroup(),
        Make.Corner(Anchor.BottomLeft, aim),
        Make.Corner(Anchor.BottomRight, jump),
    };
}
