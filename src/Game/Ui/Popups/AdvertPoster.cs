/*
 * Reads the adverts from a JSON config when the component is created, then fills the poster's
 * texts and images from one card per call of ShowNext.
 */
using Engine;

namespace ChannelIF;

/// <summary>Shows one advertised dish after another, beginning with a random one.</summary>
public sealed class AdvertPoster : Component
{
    private Card[] cards = [];
    private int shown;

    public void ShowNext()
    {
        // Steps on before it reads, and wraps round: with 4 cards and shown at 3, shown becomes 4
        // and 4 % 4 picks card 0.
        var card = cards[++shown % cards.Length];
        Object.Need<Text>("Title").Text = card.title;
        Object.Need<Text>("Words").Text = card.words;
        Object.Need<Image>("Stage/Cat").Source = card.cat;
        Object.Need<Image>("Stage/Dish").Source = card.dish;
    }

    protected override void Created()
    {
        cards = ObjectJson.Read<Card[]>(World.Content.ReadText("Config/Adverts")!)!;
        shown = World.Random.Next(cards.Length);
        ShowNext();
    }

    [Serializable]
    private sealed class Card
    {
        public string title = "";
        public string words = "";
        public string dish = "";
        public string cat = "";
    }
}
