namespace Tolvar.Shared;

public interface IIdentified
{
    string Id { get; }
}
