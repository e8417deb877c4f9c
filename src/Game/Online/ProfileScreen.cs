namespace Mirevale.Online;

[NotBuilt]
public class ProfileScreen : Component;
