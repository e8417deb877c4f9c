namespace Mirevale.Effects;

public class UIEffectAnimator : ShineAnimator
{
    public UIEffect UIEffect;

    protected override void Show(float position) => UIEffect.Position = position;
}
