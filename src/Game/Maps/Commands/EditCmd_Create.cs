using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Create(SO_MapObjectInfo info, Vector2 position) : EditCommand
{
    const float FeedbackTime = 0.1f,   // seconds, real time
        PunchAmount = 0.1f,   // fraction of the object's size
        ShakeAngle = 5;   // degrees
    const int VibrationCount = 13;

    Vector2 _position = position;

    public UUID createRef { get; } = UUID.New();

    /// <summary>Creates the object and selects it.</summary>
    public override void Do()
    {
        MapObject mapObject = Map.CreateObject(info, createRef);
        mapObject.SetPosition(_position);
        mapObject.Object.PunchScale(new(PunchAmount), FeedbackTime, VibrationCount).InRealTime();
        mapObject.Object.ShakeAngle(ShakeAngle, FeedbackTime, VibrationCount).InRealTime();
        Map.SelectObjects([mapObject]);
    }

    /// <summary>Moves the object to its final position, where redoing the command recreates it.</summary>
    public void SetFinalPosition(Vector2 position)
    {
        _position = position;
        Map.GetByRef(createRef)!.SetPosition(position);
    }

    public override void Undo() => Remove([createRef]);
}
