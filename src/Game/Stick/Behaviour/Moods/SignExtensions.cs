namespace Mirevale.Stick.Behaviour.Moods;

static class SignExtensions
{
    /// <summary>Shows a sign with a short bounce.</summary>
    public static void Pop(this SpriteVisual sign)
    {
        sign.Enabled = true;
        Tween.Complete(sign.Object);
        sign.Object.PunchScale(sign.Object.Scale * 1.2f, 0.25f);
    }
}
