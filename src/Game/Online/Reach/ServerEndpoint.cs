namespace Mirevale.Online.Reach;

public class ServerEndpoint
{
    public string? WebsiteUrl;
    public string? ServerUrl;
    public string? ApiUrl;
}
