using Velmor.Boundary;

namespace Velmor.Game.Text;

partial class MessageWindow
{
    /// <summary>One element of a message: a letter, a blank, a button's picture or a tag.</summary>
    public sealed class Character
    {
        public MessageTags tag;

        /// <summary>One sign, or the markup of a picture; empty for a tag that shows nothing.</summary>
        public string text = "";

        public int fontSize;

        /// <summary>Frames before the next record begins.</summary>
        public int waitFrames;

        /// <summary>Frames in which it fades in; 0 for at once.</summary>
        public int fadeSpeed;

        public int fadeOutSpeed;

        /// <summary>One of the <see cref="MessageColor"/>s.</summary>
        public int color;

        public bool drawable;

        /// <summary>It only keeps a distance.</summary>
        public bool emptyCharacter;

        /// <summary>How far an eased fade has gathered speed.</summary>
        public int fadeSpeedNow;

        /// <summary>How many steps its fade takes in one frame.</summary>
        public int fadeSpeedElapsed;

        /// <summary>Its place among the signs of its page; -1 for none.</summary>
        public int textMeshIndex;

        public float displayAlpha;

        public Character() => Reset();

        internal void Reset()
        {
            tag = MessageTags.TAG_NONE;
            text = "";
            fontSize = 10;
            color = MessageColor.CHAR_DEFAULT_COLOR;
            waitFrames = 0;
            fadeSpeed = 0;
            fadeOutSpeed = 0;
            drawable = false;
            emptyCharacter = false;
            fadeSpeedNow = 0;
            fadeSpeedElapsed = 1;
            textMeshIndex = -1;
            displayAlpha = 0;
        }
    }

    /// <summary>The records that no window uses at present.</summary>
    public sealed class CharacterPool
    {
        public const int MaxPoolCount = int.MaxValue;

        readonly Queue<Character> returned = [];

        public static CharacterPool Shared => Run.Current.Get<CharacterPool>();

        public int Count => returned.Count;

        public Character Rent() => returned.TryDequeue(out var oldest) ? oldest : new Character();

        public void Return(Character instance)
        {
            ArgumentNullException.ThrowIfNull(instance);
            if (Count + 1 == MaxPoolCount) throw new InvalidOperationException("Reached Max PoolSize");
            instance.Reset();
            returned.Enqueue(instance);
        }

        public void Clear() => returned.Clear();
    }
}
