namespace Engine;

/// <summary>How to combine the values of two touching surfaces. If their modes differ, the one with the higher number wins.</summary>
public enum CombineMode { Average = 0, Multiply = 1, Minimum = 2, Maximum = 3 }
