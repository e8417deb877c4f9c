namespace Mirevale.Effects.Styles;

/// <summary>Holds the current scene's colour style.</summary>
public class StyleManager : Component
{
    public static StyleManager Instance;

    public SO_Style Style;

    public void Init()
    {
        Instance = this;
        Style.Init();
    }

    /// <summary>Applies the style to the whole scene, including inactive objects.</summary>
    public void SetGlobalStyle()
    {
        Style.Init();
        Scenes.All<IStylized>(includeInactive: true).ForEach(stylized => stylized.SetStyle(Style));
    }

    /// <summary>Applies the style to an object that was added later, and to all its children.</summary>
    public void SetStyle(SceneObject root) => root.GetAllInChildren<IStylized>(includeInactive: true).ForEach(stylized => stylized.SetStyle(Style));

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
