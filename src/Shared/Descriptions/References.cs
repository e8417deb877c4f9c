namespace Tolvar.Shared;

/// <summary>Lists that the game and its backend share.</summary>
public class References(IReferenceLoader loader)
{
    public async Task Load() => await loader.LoadFile("references.json");
}
