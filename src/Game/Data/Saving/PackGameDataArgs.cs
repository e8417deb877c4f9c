namespace Mirevale.Data.Saving;

public class PackGameDataArgs
{
    public bool WriteMaps;   // include the player's own maps
}
