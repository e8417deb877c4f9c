namespace Mirevale.Hud.Widgets;

/// <summary>A heart in a health bar.</summary>
public class UIHeart : Component
{
    const float TintTime = 0.1f;   // seconds, real time

    public UiRect Root;
    public Animator Animator;

    /// <summary>The full heart, which covers the lost one.</summary>
    public Image Image;
    public UIEffect_Tint Tint;

    public MReactiveProperty<HeartState> State { get; } = new(HeartState.Dead);

    protected override void OnEnabled() => State.Subscribe(OnStateChanged, callOnSubscribe: true);

    protected override void OnDisabled() => State.Unsubscribe(OnStateChanged);

    void OnStateChanged(HeartState prev, HeartState next)
    {
        bool hasChanged = prev != next;
        if (next is HeartState.None or HeartState.Extra)
            return;
        Animator.Play($"{next}", startProgress: hasChanged ? 0 : 1);
        if (!hasChanged)
            return;
        if (next == HeartState.Dead)
        {
            Tween.Complete(Tint);
            Tween.Value(Tint, 1, 0, TintTime, value => Tint.Value = value).InRealTime();
        }
        else
        {
            Tween.Complete(Root.Object);
            Root.Object.PunchScale(new(0.2f), 0.1f).InRealTime();
        }
    }

    internal static SceneObject Build(float size)
    {
        var heart = new UIHeart
        {
            Root = UiRect.Fill(),
            Animator = new() { Motions = Assets.Get<MotionSet>("UI/Motions/Heart") },
            Image = new() { Sprite = Assets.Get<Sprite>("Menus/campaign-signs#heart"), KeepsAspect = true, CatchesPointer = false },
        };
        heart.Tint = new() { Image = heart.Image };
        return new("UIHeart")
        {
            new LayoutSize(size, size), heart, heart.Animator,
            new SceneObject("root")
            {
                heart.Root,
                new SceneObject("lost") { new Image { Sprite = Assets.Get<Sprite>("Menus/campaign-signs#heart-lost"), KeepsAspect = true, CatchesPointer = false } },
                new SceneObject("heart") { heart.Image, heart.Tint },
            },
        };
    }
}
