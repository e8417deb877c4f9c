using Mirevale.Data.Look;
using Mirevale.Gameplay;

namespace Mirevale.Progression.Levels;

/// <summary>A star of the win screen, which lands on its shadow if it was earned.</summary>
public class LevelStarDrawer : Component
{
    public Image BackgroundImage;
    public Image FullImage;
    public Animator Animator;
    public Label BottomText;

    Action? _onAnimationEnded;

    public LevelStarType StarType { get; private set; }

    /// <param name="delay">In real seconds.</param>
    /// <param name="callback">Called when it has landed.</param>
    public void Draw(LevelStarType type, bool show, float delay = 0, Action? callback = null)
    {
        StarType = type;
        BackgroundImage.Sprite = MAssets.GetSprite($"UI/star_{type}_gray");
        FullImage.Sprite = MAssets.GetSprite($"UI/star_{type}_color");
        Animator.Play("BeforeShow");
        if (!show)
            return;
        _onAnimationEnded = callback;
        this.WaitRealtime(() => Animator.Play("Show"), delay);
    }

    [SceneCall]
    public void OnAnimationEnded()
    {
        Action? callback = _onAnimationEnded;
        _onAnimationEnded = null;
        callback?.Invoke();
    }

    [Template("Prefabs/UI/LevelStar")]
    static SceneObject Star()
    {
        var star = new LevelStarDrawer
        {
            BackgroundImage = new() { KeepsShape = true, CatchesPointer = false },
            FullImage = new() { KeepsShape = true, CatchesPointer = false },
            Animator = new() { Motions = Assets.Get<MotionSet>("UI/Motions/Star") },
            BottomText = Make.Small().Centered(),
        };
        UiRect below = UiRect.Along(Spot.Bottom, 24);
        below.Shift = new(0, -below.Extra.Y);
        star.BottomText.Object.Add(below);
        return new("star")
        {
            new LayoutSize(110, 110), star, star.Animator,
            new SceneObject("background") { star.BackgroundImage },
            new SceneObject("full") { star.FullImage },
            star.BottomText.Object,
        };
    }
}
