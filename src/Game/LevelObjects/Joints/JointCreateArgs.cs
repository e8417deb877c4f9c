namespace Mirevale.LevelObjects.Joints;

public record JointCreateArgs(Body Body, Body ConnectedBody);
