using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>A speech bubble that follows the speaker and disappears after a while.</summary>
public class StickDialogueDrawer : Component
{
    const float MaxTextWidth = 1.45f;   // metres, unless a single word is wider
    const float Margin = 0.16f, TailHeight = 0.2f;   // metres
    const float FrontExtent = 0.35f;   // metres from the tail to the bubble's edge in front of the speaker
    const int OrdersPerBubble = 3;   // sorting orders each bubble uses, from its background to its text
    const float RiseTime = 0.15f;   // seconds (real time) to move above another bubble

    /// <summary>The bubbles on screen, oldest first.</summary>
    static readonly List<StickDialogueDrawer> VisibleBubbles = [];
    static int _bubbleCount;

    SceneObject? _followT;
    float _verticalOffset, _verticalSpeed;

    public TextVisual Text;
    public SpriteVisual Rend;

    /// <summary>The bubble's background. It extends behind the speaker, so it doesn't cover what the speaker is looking at.</summary>
    public SpriteVisual Body;
    public SceneObject Tail;
    public Animator Animator;   // plays "Show" and "Hide"

    /// <summary>The offset from the speaker's head to the tip of the tail.</summary>
    public Vector2 FollowOffset;

    public void Draw(StickDialogueDrawerArgs args)
    {
        _followT = args.FollowT;
        Text.Text = args.Text.Split(' ').MaxBy(static word => word.Length)!;
        float maxTextWidth = Math.Max(Text.Width, MaxTextWidth);
        Text.Text = args.Text;
        Rend.Sprite = args.Sprite;
        UpdateLayout(maxTextWidth);
        Follow();
        SetVerticalOffset(GetRequiredOffset());
        VisibleBubbles.Add(this);
        Animator.Play("Show");
        this.Wait(Hide, args.Duration);
    }

    public void Hide()
    {
        VisibleBubbles.Remove(this);
        Animator.Play("Hide");
    }

    [SceneCall]
    public void OnHide() => Object.Destroy();

    /// <summary>Sorts the bubble in front of all older bubbles. Otherwise, the contents of overlapping bubbles would mix.</summary>
    protected override void OnCreated() => LimbSprites.ShiftOrder(Object, OrdersPerBubble * (_bubbleCount++ % 100));

    protected override void OnLateFrame()
    {
        Follow();
        SetVerticalOffset(DampedSpring.MoveTowards(ref _verticalSpeed, _verticalOffset, GetRequiredOffset(), RiseTime, Clock.RealDelta));
    }

    protected override void OnDestroyed() => VisibleBubbles.Remove(this);

    [AtStart]
    static void Begin() => VisibleBubbles.Clear();

    /// <summary>The bubble's bounds at full size.</summary>
    Box Bounds => Box.FromCenter(Object.Position + Body.Object.LocalPosition, Body.Size);

    void Follow()
    {
        if (_followT.Exists())
            Object.Position = _followT.Position + FollowOffset;
    }

    void SetVerticalOffset(float offset)
    {
        _verticalOffset = offset;
        Object.Position += new Vector2(0, offset);
    }

    /// <summary>Returns how far the bubble has to move up so it doesn't cover older ones.</summary>
    float GetRequiredOffset()
    {
        Box original = Bounds, bounds = original;
        foreach (StickDialogueDrawer older in VisibleBubbles)
        {
            if (older == this)
                break;
            if (bounds.Overlaps(older.Bounds))
                bounds = Box.FromCenter(new(bounds.Center.X, older.Bounds.High.Y + TailHeight + bounds.Size.Y / 2), bounds.Size);
        }
        return bounds.Low.Y - original.Low.Y;
    }

    /// <summary>Fits the bubble to its contents: the sprite on the left, the text on the right.</summary>
    void UpdateLayout(float maxTextWidth)
    {
        Vector2 spriteSize = Rend.LocalBounds.Size;
        float textWidth = Math.Min(Text.Width, maxTextWidth), gap = spriteSize.X > 0 && textWidth > 0 ? Margin : 0;
        Text.MaxSize = new(textWidth, float.PositiveInfinity);
        Body.Size = new(spriteSize.X + gap + textWidth + 2 * Margin, Math.Max(spriteSize.Y, Text.Height) + 2 * Margin);
        bool facesRight = _followT?.GetInParents<SController>() is { Orientation: SOrientation.right };
        float centerY = TailHeight + Body.Size.Y / 2, left = facesRight ? FrontExtent - Body.Size.X : -FrontExtent;
        Tail.Flipped = facesRight;
        Body.Object.LocalPosition = new(left + Body.Size.X / 2, centerY);
        Rend.Object.LocalPosition = new(left + Margin + spriteSize.X / 2, centerY);
        Text.Object.LocalPosition = new(left + Margin + spriteSize.X + gap + textWidth / 2, centerY);
    }
}
