namespace Mirevale.Menus.Socials;

public class SocialsScreenData : IContainerData;
