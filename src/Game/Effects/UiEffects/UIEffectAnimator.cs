using Mirevale.Effects.Shine;

namespace Mirevale.Effects.UiEffects;

public class UIEffectAnimator : ShineAnimator
{
    public UIEffect UIEffect;

    protected override void Show(float position) => UIEffect.Position = position;
}
