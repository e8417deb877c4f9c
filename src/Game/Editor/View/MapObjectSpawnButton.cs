using Mirevale.Core.Pointer;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>A tile of the palette. A click places its object in the middle of the view; the mouse can also pull it into the map.</summary>
public class MapObjectSpawnButton : Component, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd
{
    /// <summary>How long a finger rests to read what the object is, in seconds, and how far it may stray, as a share of the screen.</summary>
    const float HoldTime = 0.75f, MaxHoldDistance = 0.03f;

    public MButton Button;

    Vector2 _pressPosition;
    Routine? _hold;

    public SO_MapObjectInfo Info { get; private set; }

    public event Action<MapObjectSpawnButton>? OnClickEvent, OnHoldEvent, OnPullEvent;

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
            _hold = this.WaitRealtime(() => OnHoldEvent?.Invoke(this), HoldTime);
    }

    public void OnPointerUp(UiPointer pointer) => _hold?.Stop();

    public void OnDragBegin(UiPointer pointer)
    {
        if (pointer.Finger == 0)
            OnPullEvent?.Invoke(this);
        else
            UiInput.Send<IDragBegin>(Object.Parent!, pointer);
    }

    /// <summary>A finger scrolls the palette.</summary>
    public void OnDrag(UiPointer pointer)
    {
        if (MInput.ScreenDistanceInPercentOfMinDimension(_pressPosition, pointer.Position) > MaxHoldDistance)
            _hold?.Stop();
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
