namespace Engine;

// Components implement the pointer events they need. An event first goes to the frontmost graphic under the pointer, then up through
// its parents. The first object that implements the event's interface receives it, and nothing behind that object does.

public interface IPointerDown { void OnPointerDown(UiPointer pointer); }

/// <summary>Sent to the object that was pressed, wherever the pointer is released.</summary>
public interface IPointerUp { void OnPointerUp(UiPointer pointer); }

public interface IPointerEnter { void OnPointerEnter(UiPointer pointer); }
public interface IPointerExit { void OnPointerExit(UiPointer pointer); }

/// <summary>Sent after a press and release on the same object, without a drag in between.</summary>
public interface IClick { void OnClick(UiPointer pointer); }

public interface IDragBegin { void OnDragBegin(UiPointer pointer); }
public interface IDrag { void OnDrag(UiPointer pointer); }
public interface IDragEnd { void OnDragEnd(UiPointer pointer); }
public interface IWheel { void OnWheel(UiPointer pointer); }
