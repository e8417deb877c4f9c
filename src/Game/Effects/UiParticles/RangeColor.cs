namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeColor(Color From, Color To)
{
    /// <summary>Another one at every read, on the straight way between the two.</summary>
    public Color Value => Color.Lerp(From, To, MRandom.Range(0f, 1f));
}
