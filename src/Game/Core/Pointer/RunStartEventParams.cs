namespace Mirevale.Core.Pointer;

public record struct RunStartEventParams(float runForce);
