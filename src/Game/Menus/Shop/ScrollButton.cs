namespace Mirevale.Menus.Shop;

/// <param name="Direction">How many products to scroll by. Negative numbers scroll to the left.</param>
public record ScrollButton(MButton Button, int Direction);
