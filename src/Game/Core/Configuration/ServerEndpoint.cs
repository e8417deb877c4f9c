namespace Mirevale.Core.Configuration;

public class ServerEndpoint
{
    public string? WebsiteUrl;
    public string? ServerUrl;
    public string? ApiUrl;
}
