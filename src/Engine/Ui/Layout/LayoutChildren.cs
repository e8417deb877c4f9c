namespace Engine;

/// <summary>The rectangles of the children that take room, without a list being made.</summary>
readonly struct LayoutChildren(ObjectList children)
{
    public int Count
    {
        get
        {
            int n = 0;
            foreach (UiRect _ in this)
                n++;
            return n;
        }
    }

    public Enumerator GetEnumerator() => new(children);

    public struct Enumerator(ObjectList children)
    {
        int _at = -1;
        public readonly UiRect Current => children[_at].Rect!;

        public bool MoveNext()
        {
            while (++_at < children.Count)
                if (children[_at] is { Active: true, Rect.IgnoresLayout: false })
                    return true;
            return false;
        }
    }
}
