namespace Mirevale.DevTools.Ads;

/// <summary>An action a figure performs in an ad.</summary>
public enum AdAction
{
    None = 0,   // keeps doing what it was doing
    Runs = 1,
    Flies = 2,
    Stands = 3,   // gets up first if necessary
    Collapses = 4,
    Aims = 5,   // aims its weapon to the right
    Shoots = 6,
}
