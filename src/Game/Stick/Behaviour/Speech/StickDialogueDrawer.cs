namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>A speech bubble that follows whoever speaks, and goes by itself.</summary>
public class StickDialogueDrawer : Component
{
    const float WidestText = 3, Margin = 0.2f, TailHeight = 0.2f;

    SceneObject? _followT;

    public TextVisual Text;
    public SpriteVisual Rend;

    /// <summary>Grows with what is in it. Its left end stays above the tail.</summary>
    public SpriteVisual Body;

    /// <summary>Plays "Show" and "Hide".</summary>
    public Animator Animator;

    /// <summary>From there to the tip of the tail.</summary>
    public Vector2 FollowOffset;

    public void Draw(StickDialogueDrawerArgs args)
    {
        _followT = args.FollowT;
        Follow();
        Text.Text = args.Text;
        Rend.Sprite = args.Sprite;
        Arrange();
        Animator.Play("Show");
        this.Wait(Hide, args.Duration);
    }

    public void Hide() => Animator.Play("Hide");

    [SceneCall]
    public void OnHide() => Object.Destroy();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (_followT.Exists())
            Object.Position = _followT.Position + FollowOffset;
    }

    /// <summary>The picture, then the text, side by side.</summary>
    void Arrange()
    {
        Vector2 picture = Rend.LocalBounds.Size;
        float textWidth = Math.Min(Text.Width, WidestText), gap = picture.X > 0 && textWidth > 0 ? Margin : 0;
        Text.Room = new(textWidth, float.PositiveInfinity);
        Body.Size = new(picture.X + gap + textWidth + 2 * Margin, Math.Max(picture.Y, Text.Height) + 2 * Margin);
        float middle = TailHeight + Body.Size.Y / 2, left = -1.5f * Margin;
        Body.Object.LocalPosition = new(left + Body.Size.X / 2, middle);
        Rend.Object.LocalPosition = new(left + Margin + picture.X / 2, middle);
        Text.Object.LocalPosition = new(left + Margin + picture.X + gap + textWidth / 2, middle);
    }
}
