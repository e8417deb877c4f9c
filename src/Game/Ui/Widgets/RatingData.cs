namespace Mirevale.Ui.Widgets;

public record struct RatingData(float Value);
