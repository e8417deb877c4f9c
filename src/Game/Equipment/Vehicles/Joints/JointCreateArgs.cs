namespace Mirevale.Equipment.Vehicles.Joints;

public record JointCreateArgs(Body Body, Body ConnectedBody);
