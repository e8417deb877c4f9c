namespace Mirevale.Services;

[NotBuilt]
public class ReviewSystem : Component
{
    public void Init()
    {
    }
}
