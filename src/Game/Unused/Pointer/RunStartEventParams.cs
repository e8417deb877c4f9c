namespace Mirevale.Unused.Pointer;

public record struct RunStartEventParams(float runForce);
