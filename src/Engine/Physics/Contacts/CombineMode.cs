namespace Engine;

/// <summary>How the values of two touching surfaces become one. Where they disagree, the higher number decides.</summary>
public enum CombineMode { Average = 0, Multiply = 1, Minimum = 2, Maximum = 3 }
