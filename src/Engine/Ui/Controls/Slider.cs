using System.Numerics;

namespace Engine;

/// <summary>Lets the player choose a value by pressing and dragging.</summary>
public sealed class Slider : LayoutComponent, ILayout, IPointerDown, IDrag
{
    float _value;

    public float Low { get; set => Set(ref field, value); }
    public float High { get; set => Set(ref field, value); } = 1;
    public bool WholeNumbers { get; set => Set(ref field, value); }

    /// <summary>An optional child that covers the track up to the value.</summary>
    public SceneObject? FilledTrack { get; set => Set(ref field, value); }

    /// <summary>An optional child that is placed at the value.</summary>
    public SceneObject? Knob { get; set => Set(ref field, value); }

    public float Value
    {
        get => Math.Max(Low, Math.Min(WholeNumbers ? MathF.Round(_value) : _value, High));
        set
        {
            float previousValue = Value;
            SetWithoutNotify(value);
            if (Value != previousValue && HasObject)
                Changed?.Invoke(Value);
        }
    }

    /// <summary>Called when the value changes, except while the slider is being built.</summary>
    public Action<float>? Changed;

    public void SetWithoutNotify(float value) => Set(ref _value, value);

    void IPointerDown.OnPointerDown(UiPointer pointer) => SetValueFromPointer(pointer);
    void IDrag.OnDrag(UiPointer pointer) => SetValueFromPointer(pointer);

    void SetValueFromPointer(UiPointer pointer)
    {
        Box area = Object.Rect!.Rect;
        Value = Low + (High - Low) * Math.Clamp((pointer.PositionIn(Object).X - area.Low.X) / Math.Max(1, area.Size.X), 0, 1);
    }

    void ILayout.Arrange(Vector2 size)
    {
        float valuePosition = High > Low ? size.X * (Value - Low) / (High - Low) : 0;
        foreach (SceneObject child in Object.Children)
            if (child.Active)
                child.Rect!.PlaceByAnchors(new(new(child == Knob ? valuePosition : 0, 0), new(child == Knob || child == FilledTrack ? valuePosition : size.X, size.Y)));
    }
}
