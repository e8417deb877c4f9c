namespace Mirevale.Ui.Effects;

/// <summary>Moves with the camera, but less the farther away it is.</summary>
[NotBuilt]
public class Parallax : Component
{
    public void Init()
    {
    }
}
