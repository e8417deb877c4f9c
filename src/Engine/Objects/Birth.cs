namespace Engine;

/// <summary>
/// Trees coming to life together: all can be found, then all are created, then all are enabled, each time from the leaves up.
/// Who is added to them meanwhile is born with them.
/// </summary>
sealed class Birth
{
    List<Component>? _created = [];

    /// <summary>From here on its components may be enabled.</summary>
    public bool IsOver => _created is null;

    public static void Of(Scene scene, params ReadOnlySpan<SceneObject> tops)
    {
        var birth = new Birth();
        birth.Join(scene, tops);
        List<Component> created = birth._created!;
        birth._created = null;
        foreach (Component c in created)
            c.TellSwitch();
    }

    public void Join(Scene scene, params ReadOnlySpan<SceneObject> tops)
    {
        foreach (SceneObject top in tops)
            top.Enter(scene, this);
        foreach (Component c in Walk.LeavesFirst(tops))
            c.Switch();
        foreach (Component c in Walk.LeavesFirst(tops))
            Join(c);
    }

    public void Join(Component c)
    {
        if (c.IsGone || c.IsCreated)
            return;
        _created?.Add(c);
        c.Create();
    }
}
