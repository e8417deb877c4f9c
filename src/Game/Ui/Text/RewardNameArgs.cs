namespace Mirevale.Ui.Text;

public class RewardNameArgs
{
    /// <summary>Names the kind of product before it.</summary>
    public bool AddCategory;
}
