namespace Mirevale.Unused.Widgets;

/// <summary>Fades whole parts of the interface in and out.</summary>
public static class UIAlpha
{
    public const float defaultDuration = 0.3f;

    static readonly HashSet<UiGroup> Fading = [];

    /// <summary>Ends with the object switched on or off. A fade that is still running goes on to its own end.</summary>
    /// <param name="considerRaycastBlocking">Lets presses through for the first quarter of the time.</param>
    public static void Lerp(SceneObject go, bool visible, float duration = defaultDuration, bool considerRaycastBlocking = false)
    {
        bool isBorrowed = go.Get<UiGroup>() == null;
        UiGroup group = go.Get<UiGroup>() ?? go.Add(new UiGroup());
        group.Alpha = visible ? 0 : 1;
        if (!Fading.Add(group))
            return;
        if (considerRaycastBlocking)
            LetPressesThrough(group, duration / 4).Forget();
        Fade(group, visible, duration, isBorrowed).Forget();
    }

    static async Task Fade(UiGroup group, bool visible, float duration, bool isBorrowed)
    {
        if (visible)
            group.Object.Active = true;
        Tween.Stop(group);
        bool isComplete = await group.TweenAlpha(visible ? 1 : 0, duration).InRealTime().With(Ease.OutSine);
        Fading.Remove(group);
        if (!isComplete)
            return;
        group.Object.Active = visible;
        if (isBorrowed)
            group.Destroy();
    }

    static async Task LetPressesThrough(UiGroup group, float seconds)
    {
        bool blocksPointer = group.BlocksPointer;
        group.BlocksPointer = false;
        await After.RealSeconds(seconds);
        group.BlocksPointer = blocksPointer;
    }

    [AtStart]
    static void Forget() => Fading.Clear();
}
