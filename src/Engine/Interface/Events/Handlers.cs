namespace Velmor.Engine;

/// <summary>Takes the pointer's arrival over the object or anything below it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

/// <summary>Takes the pointer's departure from the object and all below it.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Takes presses.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>Takes the release of a press that began here.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Takes clicks: pressed and released over the same object, without a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Learns of a press that may become a drag.</summary>
public interface IInitializeDrag { void OnInitializeDrag(PointerEvent e); }

/// <summary>Takes the beginning of a drag; only who also takes <see cref="IDrag"/> is asked.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>Takes every move of a drag.</summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>Takes the end of a drag, after the drop.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Takes what is dropped here; <see cref="PointerEvent.Dragged"/> says what.</summary>
public interface IDrop { void OnDrop(PointerEvent e); }

/// <summary>Takes turns of the wheel.</summary>
public interface IScroll { void OnScroll(PointerEvent e); }

/// <summary>Becomes the selected object.</summary>
public interface ISelect { void OnSelect(EventData e); }

/// <summary>Is not the selected object any more.</summary>
public interface IDeselect { void OnDeselect(EventData e); }

/// <summary>Runs every frame while the object is selected.</summary>
public interface IUpdateSelected { void OnUpdateSelected(EventData e); }

/// <summary>Takes moves by keys or pad while the object is selected.</summary>
public interface IMove { void OnMove(MoveEvent e); }

/// <summary>Takes the confirm button while the object is selected.</summary>
public interface ISubmit { void OnSubmit(EventData e); }

/// <summary>Takes the cancel button while the object is selected.</summary>
public interface ICancel { void OnCancel(EventData e); }
