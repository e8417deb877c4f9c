using Mirevale.Effects.Shine;

namespace Mirevale.Unused.Effects;

public class ShineSpriteAnimator : ShineAnimator
{
    public ShineSprite ShineSprite;

    protected override void Show(float position) => ShineSprite.SetPercent(position);
}
