namespace Mirevale.Core.Numbers;

/// <summary>An item that can be picked at random. Its chance is proportional to its weight.</summary>
public interface IRandomWeight
{
    int RandomWeight { get; }
}
