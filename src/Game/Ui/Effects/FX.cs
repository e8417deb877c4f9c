namespace Mirevale.Ui.Effects;

[NotBuilt]
public class FX : Component
{
    public static FX inst;

    public void Tick()
    {
    }

    /// <summary>A stain and its sounds, if the player wants to see blood. Without a name it is the usual stain.</summary>
    public static void BloodSplatter(Vector2 position, float scale, string customDecal)
    {
    }

    /// <summary>Plays a particle effect, turned by an angle.</summary>
    public static void Particle(string name, Vector2 position, float rotation, bool defaultPathPrefix = true)
    {
    }
}
