using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Lets the player pick the object that another object's property refers to. Everything they can't pick turns grey.</summary>
public partial class MapEditor
{
    PickModeArgs? _pick;

    public MReactiveProperty<MapObject?> PickedObject { get; } = new(null);

    public void StartPickMode(PickModeArgs args)
    {
        _pick = args;
        PickedObject.Value = args.InitialObject;
        CurrentEditMode.Value = EditMode.Pick;
        UI.EnablePickMode(true);
        Camera.EnableMask(Map.Objects.Where(args.Allows).SelectMany(static mapObject => mapObject.MaskRends));
    }

    public void ExitPickMode()
    {
        _pick = null;
        CurrentEditMode.Value = EditMode.None;
        UI.EnablePickMode(false);
        Camera.EnableMask(null);
    }

    void Pick(MapObject? picked)
    {
        PickedObject.Value = picked;
        _pick!.OnPicked(picked);
        PlaySound(picked == null ? DeselectAudio : SelectAudio);
    }
}
