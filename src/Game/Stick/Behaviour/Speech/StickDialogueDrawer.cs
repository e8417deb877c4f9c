using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>A speech bubble that follows whoever speaks, and goes by itself.</summary>
public class StickDialogueDrawer : Component
{
    /// <summary>No bubble is wider than a figure is tall, unless a single word is.</summary>
    const float MaxTextWidth = 1.45f;
    const float Margin = 0.16f, TailHeight = 0.2f;

    /// <summary>How far the body reaches beyond the tail, to the front.</summary>
    const float FrontExtent = 0.35f;

    /// <summary>So many orders lie between its body and its text.</summary>
    const int OrdersPerBubble = 3;

    /// <summary>In real seconds, until it has risen above another one.</summary>
    const float RiseTime = 0.15f;

    /// <summary>All that are there to be read, the oldest first.</summary>
    static readonly List<StickDialogueDrawer> VisibleBubbles = [];
    static int _bubbleCount;

    SceneObject? _followT;
    float _rise, _riseSpeed;

    public TextVisual Text;
    public SpriteVisual Rend;

    /// <summary>Grows with what is in it, away from whom the figure faces: what happens between the two stays in view.</summary>
    public SpriteVisual Body;
    public SceneObject Tail;

    /// <summary>Plays "Show" and "Hide".</summary>
    public Animator Animator;

    /// <summary>From there to the tip of the tail.</summary>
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
        SetRise(GetRequiredRise());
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

    /// <summary>In front of those that were there before, or one would read both at once.</summary>
    protected override void OnCreated() => LimbSprites.ShiftOrder(Object, OrdersPerBubble * (_bubbleCount++ % 100));

    protected override void OnLateFrame()
    {
        Follow();
        SetRise(Smooth.Damp(ref _riseSpeed, _rise, GetRequiredRise(), RiseTime, Clock.RealDelta));
    }

    protected override void OnDestroyed() => VisibleBubbles.Remove(this);

    [AtStart]
    static void Begin() => VisibleBubbles.Clear();

    /// <summary>Where its body is, as large as it will be.</summary>
    Box Bounds => Box.FromCenter(Object.Position + Body.Object.LocalPosition, Body.Size);

    void Follow()
    {
        if (_followT.Exists())
            Object.Position = _followT.Position + FollowOffset;
    }

    void SetRise(float height)
    {
        _rise = height;
        Object.Position += new Vector2(0, height);
    }

    /// <summary>So high it has to stand above where it belongs that one can read those that were there before it, wherever their speakers have gone.</summary>
    float GetRequiredRise()
    {
        Box start = Bounds, bounds = start;
        foreach (StickDialogueDrawer older in VisibleBubbles)
        {
            if (older == this)
                break;
            if (bounds.Overlaps(older.Bounds))
                bounds = Box.FromCenter(new(bounds.Center.X, older.Bounds.High.Y + TailHeight + bounds.Size.Y / 2), bounds.Size);
        }
        return bounds.Low.Y - start.Low.Y;
    }

    /// <summary>The picture, then the text, side by side.</summary>
    void UpdateLayout(float widestText)
    {
        Vector2 picture = Rend.LocalBounds.Size;
        float textWidth = Math.Min(Text.Width, widestText), gap = picture.X > 0 && textWidth > 0 ? Margin : 0;
        Text.MaxSize = new(textWidth, float.PositiveInfinity);
        Body.Size = new(picture.X + gap + textWidth + 2 * Margin, Math.Max(picture.Y, Text.Height) + 2 * Margin);
        bool looksRight = _followT?.GetInParents<SController>() is { Orientation: SOrientation.right };
        float middle = TailHeight + Body.Size.Y / 2, left = looksRight ? FrontExtent - Body.Size.X : -FrontExtent;
        Tail.Flipped = looksRight;
        Body.Object.LocalPosition = new(left + Body.Size.X / 2, middle);
        Rend.Object.LocalPosition = new(left + Margin + picture.X / 2, middle);
        Text.Object.LocalPosition = new(left + Margin + picture.X + gap + textWidth / 2, middle);
    }
}
