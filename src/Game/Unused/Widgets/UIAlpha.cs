namespace Mirevale.Unused.Widgets;

/// <summary>Fades UI elements in and out.</summary>
public static class UIAlpha
{
    public const float defaultDuration = 0.3f;

    static readonly HashSet<UiGroup> FadingGroups = [];

    /// <summary>Fades an object in or out, and deactivates it once it's invisible. If the object is already fading, continues that fade instead of starting a new one.</summary>
    /// <param name="considerRaycastBlocking">Whether to let clicks through during the first quarter of the fade.</param>
    public static void Lerp(SceneObject go, bool visible, float duration = defaultDuration, bool considerRaycastBlocking = false)
    {
        bool isTemporary = go.Get<UiGroup>() == null;
        UiGroup group = go.Get<UiGroup>() ?? go.Add(new UiGroup());
        group.Alpha = visible ? 0 : 1;
        if (!FadingGroups.Add(group))
            return;
        if (considerRaycastBlocking)
            AllowClicksThrough(group, duration / 4).Forget();
        Fade(group, visible, duration, isTemporary).Forget();
    }

    static async Task Fade(UiGroup group, bool visible, float duration, bool isTemporary)
    {
        if (visible)
            group.Object.Active = true;
        Tween.Stop(group);
        bool isComplete = await group.TweenAlpha(visible ? 1 : 0, duration).InRealTime().With(Ease.OutSine);
        FadingGroups.Remove(group);
        if (!isComplete)
            return;
        group.Object.Active = visible;
        if (isTemporary)
            group.Destroy();
    }

    static async Task AllowClicksThrough(UiGroup group, float seconds)
    {
        bool blocksPointer = group.BlocksPointer;
        group.BlocksPointer = false;
        await After.RealSeconds(seconds);
        group.BlocksPointer = blocksPointer;
    }

    [AtStart]
    static void Reset() => FadingGroups.Clear();
}
