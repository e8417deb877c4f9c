using Mirevale.Ui.Layout;

namespace Mirevale.Hud.Widgets;

/// <summary>What the boss can still bear, with a notch wherever he falls back. What he has just lost shines for a moment. While nothing can hurt him, it is locked.</summary>
public class BossBar : Component
{
    const float Width = 500, Height = 34, Rim = 5, Face = 76, Notch = 5, LockSize = 26;

    /// <summary>In real seconds, until a hit has faded.</summary>
    const float FadeTime = 0.4f;

    /// <summary>From the left end: the last hit, and before it what is left.</summary>
    public Image Late, Left;

    /// <summary>Holds them.</summary>
    public SceneObject Pieces;

    /// <summary>On what is left.</summary>
    public SceneObject Lock;
    public InkedText Name;

    readonly List<float> _notches = [0];
    float _health = 1, _late = 1, _speed;

    /// <summary>Appears above the level, full, with a notch at each of these shares.</summary>
    public static BossBar Show(string name, IEnumerable<float> notches)
    {
        BossBar bar = Assets.Get<Template>("Prefabs/UI/InGame/BossBar")!.Create<BossBar>(GameplayUI.inst.Root.Object);
        bar.Name.Text.Text = name;
        bar._notches.AddRange(notches);
        foreach (float share in notches)
            bar.Pieces.Add(new SceneObject("notch") { new UiRect { AnchorLow = new(share, 0), AnchorHigh = new(share, 1), Extra = new(Notch, 0) }, new Image { Color = Paint.Ink, CatchesPointer = false } });
        return bar;
    }

    /// <summary>A share of his whole health. At a notch the bar jumps.</summary>
    public void Set(float health, bool isLocked)
    {
        Lock.Active = isLocked;
        Left.Color = isLocked ? Paint.Locked : Paint.Crimson;
        if (_notches.Exists(notch => notch < _health && notch >= health))
            Pieces.Parent!.PunchScale(new(0.2f), 0.5f);
        Stretch(Left, _health = health);
    }

    protected override void OnFrame()
    {
        _late = _late < _health ? _health : Smooth.Damp(ref _speed, _late, _health, FadeTime / 2, Clock.RealDelta);
        Stretch(Late, _late);
    }

    static void Stretch(Image piece, float share) => piece.Get<UiRect>()!.AnchorHigh = new(share, 1);

    [Template("Prefabs/UI/InGame/BossBar")]
    static SceneObject Build()
    {
        var bar = new BossBar { Late = Piece(Paint.Cream), Left = Piece(Paint.Crimson), Name = Make.InkedTitle(size: 24).Centered() };
        bar.Lock = bar.Left.Object.Add(new SceneObject("lock") { UiRect.At(Anchor.Right, new(LockSize), new(-LockSize, 0)), Make.Icon("lock", LockSize).Object });
        bar.Pieces = new("pieces") { UiRect.Fill(new Insets(Face / 2, Rim, Rim, Rim)), bar.Late.Object, bar.Left.Object };
        bar.Name.Object.Add(UiRect.At(Anchor.Top, new(Width, 30), new(0, 30)));
        return new("BossBar")
        {
            bar, UiRect.Fill(), new UprightPlace(UiRect.Fill(new Insets(0, 0, 0, 84))),
            new SceneObject("bar")
            {
                UiRect.At(Anchor.Top, new(Width, Height), new(0, -46)), Make.Plate("bar"), bar.Pieces, bar.Name.Object,
                new SceneObject("face") { UiRect.At(Anchor.Left, new(Face), new(-Face / 2, 0)), new Image { Sprite = Assets.Get<Sprite>("UI/boss-face"), CatchesPointer = false } },
            },
        };
    }

    static Image Piece(Color color)
    {
        Image piece = Make.Plate("tag");
        piece.Color = color;
        _ = new SceneObject("piece") { UiRect.Fill(), piece };
        return piece;
    }
}
