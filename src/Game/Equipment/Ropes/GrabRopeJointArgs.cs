namespace Korvo.Ropes;

/// <summary>An anchor that a held rope hangs from: how far the hand can get away from it, and which node it holds.</summary>
public record GrabRopeJointArgs(Body Rigidbody, float LinearLimit, int Node);
