using Mirevale.Core.Pointer;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>An object in the editor's palette. Clicking it places the object at the centre of the view, and dragging it with the mouse places it anywhere.</summary>
public class MapObjectSpawnButton : Component, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd
{
    const float HoldTime = 0.75f,   // seconds until a resting finger opens the object's description
        MaxHoldDistance = 0.03f;   // fraction of the screen; if a finger moves further than this, it isn't resting

    public MButton Button;

    Vector2 _pressPosition;
    Routine? _holdRoutine;

    public SO_MapObjectInfo Info { get; private set; }

    public event Action<MapObjectSpawnButton>? OnClickEvent, OnHoldEvent, OnDragOutEvent;

    public void Init(SO_MapObjectInfo info)
    {
        Info = info;
        Button.Icon!.Sprite = info.Icon;
        Button.OnClickEvent += () => OnClickEvent?.Invoke(this);
    }

    public void OnPointerDown(UiPointer pointer)
    {
        _pressPosition = pointer.Position;
        if (pointer.Finger > 0)
            _holdRoutine = this.WaitRealtime(() => OnHoldEvent?.Invoke(this), HoldTime);
    }

    public void OnPointerUp(UiPointer pointer) => _holdRoutine?.Stop();

    public void OnDragBegin(UiPointer pointer)
    {
        if (pointer.Finger == 0)
            OnDragOutEvent?.Invoke(this);
        else
            UiInput.Send<IDragBegin>(Object.Parent!, pointer);
    }

    /// <summary>Lets fingers scroll the palette. Only the mouse drags out objects.</summary>
    public void OnDrag(UiPointer pointer)
    {
        if (MInput.ScreenDistanceInPercentOfMinDimension(_pressPosition, pointer.Position) > MaxHoldDistance)
            _holdRoutine?.Stop();
        if (pointer.Finger > 0)
            UiInput.Send<IDrag>(Object.Parent!, pointer);
    }

    public void OnDragEnd(UiPointer pointer)
    {
        if (pointer.Finger > 0)
            UiInput.Send<IDragEnd>(Object.Parent!, pointer);
    }

    [Template("Prefabs/UI/MapEditor/SpawnButton")]
    static SceneObject Build()
    {
        var tile = new MapObjectSpawnButton { Button = UiKit.TileButton(86, 62) };
        tile.Button.Object.Add(tile);
        tile.Button.Object.Add(new Tooltip { Text = () => MFormat.Localize(tile.Info.NameLKey), Description = () => MFormat.Localize(tile.Info.DescriptionLKey) });
        return tile.Button.Object;
    }
}
