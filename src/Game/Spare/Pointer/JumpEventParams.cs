namespace Mirevale.Spare.Pointer;

public record struct JumpEventParams(Vector2 jumpDirection, float jumpForce);
