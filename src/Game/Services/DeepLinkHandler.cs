namespace Mirevale.Services;

[NotBuilt]
public class DeepLinkHandler;
