namespace Mirevale.Unused.Widgets;

public record struct RatingData(float Value);
