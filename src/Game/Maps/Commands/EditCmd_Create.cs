using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Create(SO_MapObjectInfo info, Vector2 position) : EditCommand
{
    const float FeedbackTime = 0.1f, PunchAmount = 0.1f, ShakeAngle = 5;
    const int Vibrations = 13;

    Vector2 _position = position;

    public UUID createRef { get; } = UUID.New();

    /// <summary>What was placed is selected.</summary>
    public override void Do()
    {
        MapObject o = Map.CreateObject(info, createRef);
        o.SetPosition(_position);
        o.Object.PunchScale(new(PunchAmount), FeedbackTime, Vibrations).InRealTime();
        o.Object.ShakeAngle(ShakeAngle, FeedbackTime, Vibrations).InRealTime();
        Map.SelectObjects([o]);
    }

    /// <summary>While the player still holds it.</summary>
    public void Move(Vector2 position)
    {
        _position = position;
        Map.GetByRef(createRef)!.SetPosition(position);
    }

    public override void Undo() => Remove([createRef]);
}
