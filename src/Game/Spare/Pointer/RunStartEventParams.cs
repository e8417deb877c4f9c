namespace Mirevale.Spare.Pointer;

public record struct RunStartEventParams(float runForce);
