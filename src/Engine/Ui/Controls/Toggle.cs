namespace Engine;

/// <summary>Switched on and off by clicks.</summary>
public sealed class Toggle : Component, IClick
{
    bool _on;

    /// <summary>Seen while it is on.</summary>
    public SceneObject? Mark { get; set { field = value; Show(); } }

    public bool On
    {
        get => _on;
        set
        {
            if (value == _on)
                return;
            SetQuietly(value);
            if (HasObject)
                Changed?.Invoke(value);
        }
    }

    /// <summary>Not called while it is being built.</summary>
    public Action<bool>? Changed;

    public void SetQuietly(bool on)
    {
        _on = on;
        Show();
    }

    void IClick.OnClick(UiPointer pointer) => On = !On;

    void Show()
    {
        if (Mark.Exists())
            Mark.Active = _on;
    }
}
