/*
 * Keeps four fixed tables: drawn levels, categories for ambiguous answers, the words of the first
 * season and the anagram pairs. They are filled together when the class is first used. The word
 * lists are split at any white space, so line breaks in them mean nothing, and a word repeated in
 * FirstWords counts once. Lookups respect case, so entries must stay in capitals. Anagrams keeps
 * its order, so inserting a pair shifts those after it. A pair without a slash throws while the
 * tables are being filled, and then the whole class is unusable.
 */
namespace KestovarWords.ContentSmith;

/// Content that people chose, not the search: the first minutes decide whether somebody stays.
public static class Handpicked
{
    /// Levels drawn as they will stand on the screen.
    public static readonly IReadOnlyDictionary<(int Season, int Level), string> Drawings = new Dictionary<(int, int), string>
    {
        // Each text line is a row and each dot an empty cell; the indentation of the closing
        // quotes is cut off, so rows begin at their first letter. Rows of one drawing have equal
        // width. This one reads SUN and PIE across, SOAP and NOSE down. Corner letters belong to
        // two words: changing the S touches both SUN and SOAP. The words of all three drawings are
        // also in FirstWords, and the third holds ECHO and MOON, the two answers listed in
        // Categories.
        [(1, 1)] = """
            SUN
            O.O
            A.S
            PIE
            """,
        [(1, 2)] = """
            RAIN
            I..E
            N..S
            GOAT
            """,
        [(1, 3)] = """
            DREAM
            ..C.O
            ..H.O
            CROWN
            """,
    };

    /// The category to take for answers with more than one clue.
    public static readonly IReadOnlyDictionary<string, string> Categories = new Dictionary<string, string>
    {
        ["MOON"] = "Night Sky",
        ["ECHO"] = "Light and Sound",
    };

    /// Words that everybody knows and likes: the whole first season is made of them.
    public static readonly IReadOnlySet<string> FirstWords = new HashSet<string>("""
        BAT BED BEE BUS CAT COW FOX GUM HAT HAY ICE JAM KEY MUG NUT OAK OWL PEA PEN PIE RED SUN TAP TEA TEN TOE TOP WEB
        BARN BEAN BEAR BELT BOOK BOOT BULB CAKE CAVE COAL CORN CRAB CUBE DOLL DOVE DUCK EAST ECHO FORK FROG FUEL GLUE GOAT
        GOLD GOLF GULL HALF HAND HARP HILL HOOD HOOP HOSE INCH IRON JUNE KING KITE KIWI LAMB LAMP LEAF LION MARS MAZE MILK
        MITT MOLE MOON MOTH NEST NINE NOON NOSE PAIR PINK PONY PURR RAFT RAIN RAKE RICE RING ROAR ROPE ROSE RUBY SALT
        SAND SEAL SEED SILK SLED SNOW SOAP SOCK SOFA STAR STEW SWAN TAXI TEAR TENT TIDE TIRE TOAD WASP WAVE WELL WIND WING
        WOOL WORM YARD YAWN ZERO
        ACORN ALARM ANGEL APPLE APRIL BAGEL BEANS BEARD BINGO BOOTS BREAD BRUSH CAMEL CHALK CHESS CLIFF CLOUD CORAL
        CROWN CRUMB DAISY DONUT DOZEN DREAM EAGLE EIGHT ELBOW FENCE FLOOR FLOUR FLUTE GHOST GLOBE GOOSE GREEN HIPPO HORSE
        HOTEL IGLOO JEANS JOKER JUICE KOALA LLAMA LUNCH MOUSE MOUTH MUMMY OLIVE ONION OTTER PAINT PETAL PIANO PIZZA
        PLANE PLATE PUPPY QUEEN ROBIN RULER SALSA SEVEN SHARK SHEEP SLIDE SNAIL SNORE SPADE SPOON STAMP STEAM STONE STOOL
        SUGAR SUSHI SWING TABLE TEDDY THUMB TIARA TORCH TOWER TRUNK WAGON WALTZ WHALE WHEEL WHITE YACHT ZEBRA
        BANANA BASKET BEAVER BREEZE BRIDGE BUBBLE BUTTON CACTUS CAMERA CANDLE CANYON CARPET CARROT CHERRY CIRCLE CLOVER COOKIE
        CRAYON DONKEY DRAGON ERASER FOREST FRIDGE GUITAR HAMMER ICICLE ISLAND JIGSAW JUNGLE KETTLE KNIGHT LADDER
        MAGNET MIRROR NEEDLE ORANGE PARROT PEBBLE PICKLE PICNIC PLANET POTATO PUPPET RIBBON ROCKET SAFARI SALMON SHADOW
        SHIELD SHOVEL SILVER SNEEZE SOCCER SPIDER SPRING TENNIS THRONE TICKET TOMATO TROPHY TUNNEL TURKEY TWELVE VIOLIN WALLET
        WINDOW YELLOW YOGURT ZIPPER
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// One pair for each season from the second on: familiar words whose kinship is a small surprise.
    public static readonly IReadOnlyList<(string, string)> Anagrams =
    [
        .. """
            LEMON/MELON EARTH/HEART SMILE/SLIME CANOE/OCEAN BREAD/BEARD NORTH/THORN ASLEEP/PLEASE DAIRY/DIARY PLAYER/REPLAY QUIET/QUITE
            GARDEN/DANGER BEDROOM/BOREDOM PEACH/CHEAP LISTEN/SILENT BELOW/ELBOW THRONE/HORNET STATE/TASTE DRAWER/REWARD CHAIN/CHINA
            NIGHT/THING AUCTION/CAUTION PARIS/PAIRS STREAM/MASTER WIVES/VIEWS MARRIED/ADMIRER STUDY/DUSTY ABOARD/ABROAD TRAINER/TERRAIN
            RESCUE/SECURE COMICS/COSMIC INSTEAD/STAINED PATROL/PORTAL GATEWAY/GETAWAY SOURCE/CRUSOE PROTEIN/POINTER RESPECT/SCEPTER
            EXCEPT/EXPECT CREATOR/REACTOR MARTIAL/MARITAL
            """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(pair => (pair.Split('/')[0], pair.Split('/')[1])),
    ];
}
