namespace Engine;

/// <summary>The direction in which a filled image grows.</summary>
public enum FillDirection { Right, Left, Up, Down, Clockwise, CounterClockwise }
