namespace Mirevale.Hud.Stages;

/// <summary>Builds the buttons of stages. They lie where those of the free figure do, so that thumbs find them in flight.</summary>
static class StageButtons
{
    internal const float LargeSize = 124;

    public static MButton Turn(string icon) => Make.IconButton(icon, HudTemplates.LargeButton).Silent();

    /// <summary>What most players want next.</summary>
    public static MButton Large(string icon) => Picture(icon).WithShootKey();

    /// <summary>The same for looking at.</summary>
    internal static MButton Picture(string icon) => Make.IconButton(icon, LargeSize, Paint.Sun).Silent();

    /// <summary>To aim, and to jump.</summary>
    public static SceneObject AimGroup(MButton left, MButton right, MButton jump) => new("aim", active: false)
    {
        UiRect.Fill(), new UiGroup(),
        Make.Corner(Spot.BottomLeft, left, right),
        Make.Corner(Spot.BottomRight, jump),
    };

    static MButton WithShootKey(this MButton button)
    {
        button.Object.Add(new ShootKey { Button = button });
        return button;
    }
}
