namespace Mirevale.Hud.Widgets;

/// <summary>A health bar made of hearts.</summary>
public class Healthbar_Hearts : Component
{
    public UiRect Root;
    public SceneObject HeartsContainer;
    public Template HeartTemplate;
    public int Base = 3;   // the number of hearts at full health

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

    /// <summary>Returns the centre of a heart, in pixels.</summary>
    public Vector2 GetHeartPosition(int index) => _hearts[index].Object.ToWorld(_hearts[index].Get<UiRect>()!.Rect.Center);

    /// <param name="size">The size of each heart.</param>
    internal static Healthbar_Hearts Build(float size)
    {
        var bar = new Healthbar_Hearts { Root = UiRect.Fill(), HeartTemplate = new("UIHeart", () => UIHeart.Build(size)) };
        bar.HeartsContainer = new("hearts") { bar.Root, bar, new Row { Spacing = 4, Align = Anchor.Center } };
        return bar;
    }
}
