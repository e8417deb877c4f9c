namespace Mirevale.LevelObjects;

/// <summary>Implemented by components that do their own tinting, in a colour chosen by the player. White leaves them unchanged.</summary>
public interface IDyeable
{
    Color Color { get; set; }
}
