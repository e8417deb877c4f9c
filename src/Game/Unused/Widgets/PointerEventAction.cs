namespace Mirevale.Unused.Widgets;

/// <summary>Handles a pointer event. The pointer is null if something else caused the event.</summary>
public delegate void PointerEventAction(UiPointer? pointer);
