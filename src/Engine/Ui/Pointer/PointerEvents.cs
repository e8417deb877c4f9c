namespace Engine;

// What an object can hear from a pointer: components implement what they need. The frontmost thing under the pointer is asked first, then
// what it stands in; the first object with the interface gets the event, and nobody behind it.

public interface IPointerDown { void OnPointerDown(UiPointer pointer); }

/// <summary>Comes to where the press began.</summary>
public interface IPointerUp { void OnPointerUp(UiPointer pointer); }

public interface IPointerEnter { void OnPointerEnter(UiPointer pointer); }
public interface IPointerExit { void OnPointerExit(UiPointer pointer); }

/// <summary>Pressed and released over the same object, without a drag.</summary>
public interface IClick { void OnClick(UiPointer pointer); }

public interface IDragBegin { void OnDragBegin(UiPointer pointer); }
public interface IDrag { void OnDrag(UiPointer pointer); }
public interface IDragEnd { void OnDragEnd(UiPointer pointer); }
public interface IWheel { void OnWheel(UiPointer pointer); }
