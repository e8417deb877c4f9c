namespace Engine;

/// <summary>A control that is switched on and off with a click. A double-click counts as one click.</summary>
public sealed class Toggle : Component, IClick
{
    bool _on;

    /// <summary>The object that is only visible while the toggle is on.</summary>
    public SceneObject? Mark { get; set { field = value; UpdateMark(); } }

    public bool IsOn
    {
        get => _on;
        set
        {
            if (value == _on)
                return;
            SetWithoutNotify(value);
            if (HasObject)
                Changed?.Invoke(value);
        }
    }

    /// <summary>Called when the toggle is switched, except while it is being built.</summary>
    public Action<bool>? Changed;

    public void SetWithoutNotify(bool isOn)
    {
        _on = isOn;
        UpdateMark();
    }

    void IClick.OnClick(UiPointer pointer)
    {
        if (!pointer.IsDoubleClick)
            IsOn = !IsOn;
    }

    void UpdateMark()
    {
        if (Mark.Exists())
            Mark.Active = _on;
    }
}
