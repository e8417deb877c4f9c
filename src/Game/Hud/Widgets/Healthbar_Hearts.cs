namespace Mirevale.Hud.Widgets;

/// <summary>Health that is counted in hearts.</summary>
public class Healthbar_Hearts : Component
{
    public UiRect Root;
    public SceneObject HeartsContainer;
    public Template HeartTemplate;

    /// <summary>How many there are when all is well.</summary>
    public int Base = 3;

    readonly List<UIHeart> _hearts = [];

    public void Init()
    {
        for (int i = 0; i < Base; i++)
            _hearts.Add(HeartTemplate.Create<UIHeart>(HeartsContainer));
    }

    public void Set(int amount)
    {
        for (int i = 0; i < _hearts.Count; i++)
            _hearts[i].State.Value = i < amount ? HeartState.Alive : HeartState.Dead;
    }

    /// <summary>Where a heart stands, in pixels.</summary>
    public Vector2 GetHeartPosition(int heart) => _hearts[heart].Object.ToWorld(_hearts[heart].Get<UiRect>()!.Rect.Center);

    /// <param name="size">Of each heart.</param>
    internal static Healthbar_Hearts Build(float size)
    {
        var bar = new Healthbar_Hearts { Root = UiRect.Fill(), HeartTemplate = new("UIHeart", () => UIHeart.Build(size)) };
        bar.HeartsContainer = new("hearts") { bar.Root, bar, new Row { Spacing = 4, Align = Anchor.Center } };
        return bar;
    }
}
