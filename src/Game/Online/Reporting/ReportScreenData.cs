namespace Mirevale.Online.Reporting;

public class ReportScreenData : IContainerData
{
    public string TargetId = "";
    public ReportTargetType TargetType;
}
