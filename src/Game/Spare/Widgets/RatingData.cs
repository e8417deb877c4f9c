namespace Mirevale.Spare.Widgets;

public record struct RatingData(float Value);
