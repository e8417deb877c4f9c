namespace Mirevale.Menus.Shop;

/// <param name="Direction">How many pictures of the strip it goes on.</param>
public record ScrollButton(MButton Button, int Direction);
