namespace Korvo.Ropes;

/// <summary>How to tether a figure to one of a rope's anchors: the anchor's body, the maximum distance in metres, and the anchor's node.</summary>
public record GrabRopeJointArgs(Body Rigidbody, float LinearLimit, int Node);
