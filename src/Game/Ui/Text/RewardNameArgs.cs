namespace Mirevale.Ui.Text;

public class RewardNameArgs
{
    public bool AddCategory;   // start with the type of product
}
