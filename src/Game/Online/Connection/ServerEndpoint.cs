namespace Mirevale.Online.Connection;

public class ServerEndpoint
{
    public string? WebsiteUrl;
    public string? ServerUrl;
    public string? ApiUrl;
}
