using Mirevale.Effects.Shine;
using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Hud;

/// <summary>Points at a UI element with a short message and dims the rest of the screen. Hidden whenever the element is hidden.</summary>
public class HintScreen : UIContainer<HintScreenData>
{
    const float Margin = 15, TipInset = 10;
    const float FadeTime = 0.15f;   // seconds

    static readonly Vector2 TextPadding = new(24, 16);

    const float PulseAmplitude = 0.05f;   // how much the spotlight grows and shrinks, as a fraction of its size

    public UiGroup Group;
    public UiRect HintRectT;
    public UiRect HintTipT;
    public Label HintText;
    public RadialGradientUI Gradient;

    readonly Vector2[] _corners = new Vector2[4];

    public override void Init()
    {
    }

    public override void OnShow()
    {
        Group.Alpha = 0;
        HintText.Text = Data.Text;
        HintRectT.ExtraSize = new Vector2(HintText.Width, HintText.Height) + 2 * TextPadding;
        OnTick();
    }

    public override void OnHide()
    {
    }

    public override void OnTick()
    {
        bool isVisible = Data.Target.Exists() && Data.Target.GetInChildren<Graphic>() != null;
        Group.Alpha = Math.Clamp(Group.Alpha + (isVisible ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);
        if (isVisible)
            Draw();
    }

    /// <summary>Places the hint next to its target, on the side facing the centre of the screen.</summary>
    void Draw()
    {
        float scale = ScreenManager.inst.Canvas.Factor;
        Data.Target.GetCorners(_corners);
        Vector2 center = (_corners[0] + _corners[2]) / 2, size = _corners[2] - _corners[0], boxSize = HintRectT.Size * scale;
        var directionToTarget = new Vector2(center.X < App.Size.X / 2 ? -1 : 1, center.Y < App.Size.Y / 2 ? -1 : 1);
        HintRectT.Object.Position = center - directionToTarget * (new Vector2(Margin * scale, Margin * scale + size.Y / 2) + boxSize / 2);
        (HintTipT.AnchorLow, HintTipT.AnchorHigh) = (directionToTarget / 2 + Anchor.Center, directionToTarget / 2 + Anchor.Center);
        HintTipT.Shift = -TipInset * directionToTarget;
        HintTipT.Object.Angle = Geometry.AngleOf(directionToTarget);
        Gradient.Config.Offset = center / App.Size - Anchor.Center;
        float width = 2 * Margin * scale + Math.Max(size.X, size.Y);
        Gradient.Config.Scale = 2 * App.Size.X / width * (1 + PulseAmplitude * MathF.Sin((float)(Clock.RealNow % 1) * MathF.Tau));
    }

    /// <summary>The text of the current hint, or an empty string if there is none.</summary>
    [Probe("hint.text")]
    internal static string CurrentText => Scenes.First<HintScreen>()?.HintText.Text ?? "";

    [Screen(typeof(HintScreenData))]
    static SceneObject BuildScreen()
    {
        var dimmedImage = new Image { CatchesPointer = false };
        var screen = new HintScreen
        {
            Root = UiRect.Fill(),
            ContainerAnimator = new UIContainerAnimatorWindowInstant(),
            Group = new() { BlocksPointer = false },
            HintRectT = UiRect.At(Anchor.Center, new(200, 60)),
            HintTipT = UiRect.At(Anchor.Center, new(84, 44)),
            HintText = UiKit.Line().Centered(),
            Gradient = new() { Image = dimmedImage, Config = { Gradient = new((0, Palette.Ink)) { Alphas = [(0, 0), (0.9f, 0), (1, 0.17f)] }, MultiplyByScreenWidthHeightStretch = true } },
        };
        (screen.HintText.Color, screen.HintText.Truncates) = (Palette.Ink, false);
        return new("HintScreen")
        {
            screen, screen.ContainerAnimator,
            new SceneObject("root", active: false)
            {
                screen.Root, screen.Group,
                new SceneObject("dim") { dimmedImage, screen.Gradient },
                new SceneObject("box")
                {
                    screen.HintRectT,
                    new SceneObject("tip") { screen.HintTipT, new Image { Sprite = HudParts.GetSprite("hint-tip"), CatchesPointer = false } },
                    new SceneObject("background") { new Image { Sprite = HudParts.GetSprite("hint"), Mode = ImageMode.Sliced, CatchesPointer = false } },
                    screen.HintText.Object,
                },
            },
        };
    }
}
