namespace Mirevale.Stick.Behaviour.Signs;

static class Signs
{
    /// <summary>Appears with a jerk.</summary>
    public static void Pop(this SpriteVisual sign)
    {
        sign.Enabled = true;
        Tween.Complete(sign.Object);
        sign.Object.PunchScale(sign.Object.Scale * 1.2f, 0.25f);
    }
}
