namespace Mirevale.Unused.Widgets;

/// <summary>Gets null where no pointer caused the event.</summary>
public delegate void PointerEventAction(UiPointer? pointer);
