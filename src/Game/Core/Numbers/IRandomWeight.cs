namespace Mirevale.Core.Numbers;

/// <summary>An item whose chance of being picked at random is proportional to its weight.</summary>
public interface IRandomWeight
{
    int RandomWeight { get; }
}
