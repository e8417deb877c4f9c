using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Create(CreateObjectArgs args) : EditCommand
{
    const float FeedbackTime = 0.1f, PunchAmount = 0.1f, ShakeAngle = 5;
    const int Vibrations = 13;

    public UUID createRef { get; } = UUID.New();

    public override void Do()
    {
        MapObject o = Map.CreateObject(args.info, createRef);
        o.SetPosition(args.position);
        o.Object.PunchScale(new(PunchAmount), FeedbackTime, Vibrations).InRealTime();
        o.Object.ShakeAngle(ShakeAngle, FeedbackTime, Vibrations).InRealTime();
    }

    public override void Undo() => Remove([createRef]);
}
