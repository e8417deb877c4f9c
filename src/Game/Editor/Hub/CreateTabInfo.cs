namespace Mirevale.Editor.Hub;

public class CreateTabInfo : TabInfo
{
    public string Id => Name;

    public override string LKey => $"CreateTab.Name.{Name}";
}
