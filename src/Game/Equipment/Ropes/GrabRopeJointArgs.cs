namespace Korvo.Ropes;

/// <summary>An anchor a grabbed rope hangs from: its body, how far the hands can get away from it in metres, and its node.</summary>
public record GrabRopeJointArgs(Body Rigidbody, float LinearLimit, int Node);
