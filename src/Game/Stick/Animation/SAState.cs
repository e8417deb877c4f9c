namespace Mirevale.Stick.Animation;

/// <summary>How a skeleton's limbs lay at one moment.</summary>
public class SAState
{
    public string stateName = "NewState";
    public SOrientation orientation;
    public List<SALimbState> limbs = [];
}
