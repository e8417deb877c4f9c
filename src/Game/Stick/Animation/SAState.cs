namespace Mirevale.Stick.Animation;

/// <summary>A snapshot of a skeleton's pose.</summary>
public class SAState
{
    public string stateName = "NewState";
    public SOrientation orientation;
    public List<SALimbState> limbs = [];
}
