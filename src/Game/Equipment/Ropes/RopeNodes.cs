namespace Korvo.Ropes;

/// <summary>Where a rope's nodes are, and where they were a step ago.</summary>
public record RopeNodes(Vector2[] Positions, Vector2[] OldPositions);
