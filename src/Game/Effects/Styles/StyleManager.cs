namespace Mirevale.Effects.Styles;

/// <summary>Holds the style of its scene.</summary>
public class StyleManager : Component
{
    public static StyleManager Instance;

    public SO_Style Style;

    public void Init()
    {
        Instance = this;
        Style.Init();
    }

    /// <summary>Colours all that takes its colours from styles, also what is hidden now.</summary>
    public void SetGlobalStyle()
    {
        Style.Init();
        Scenes.All<IStylized>(includeInactive: true).ForEach(each => each.SetStyle(Style));
    }

    /// <summary>The same for what has just come into the scene.</summary>
    public void SetStyle(SceneObject root) => root.GetAllInChildren<IStylized>(includeInactive: true).ForEach(each => each.SetStyle(Style));

    protected override void OnCreated() => Init();

    [Command("style.use")]
    static void Use(string name)
    {
        if (Assets.Get<SO_Style>($"Styles/{name}") is not { } style)
            return;
        Instance.Style = style;
        Instance.SetGlobalStyle();
    }
}
