namespace Mirevale.Core.Numbers;

/// <summary>Something that can be drawn by weight: the heavier, the likelier.</summary>
public interface IRandomWeight
{
    int RandomWeight { get; }
}
