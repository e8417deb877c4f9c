namespace Mirevale.Unused.Pointer;

public record struct JumpEventParams(Vector2 jumpDirection, float jumpForce);
